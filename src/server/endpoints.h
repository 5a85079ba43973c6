#pragma once

#include <string>

/// The paths of the server's API, which follow its base address.
struct Endpoints {
    static inline const std::string API_PING = "/registration/health";
    static inline const std::string API_LOGIN = "/api/login";
    static inline const std::string API_GUEST = "/registration/guest";
    static inline const std::string API_LOGOUT = "/api/logout";
    static inline const std::string API_REGISTRATION = "/registration";
    static inline const std::string API_RESET = "/registration/resetPassword";
    static inline const std::string API_USERINFO = "/api/common/getCurrentUserInfo";
    static inline const std::string API_UPDATEUSERINFO = "/api/common/updateUserInfo";
    static inline const std::string API_CHECKVERSION = "/registration/applicationValidation";
    static inline const std::string API_LOG = "/registration/appLog";
    static inline const std::string API_QUERYGAMELIST = "/api/common/queryGameList";
    static inline const std::string API_UPLOADRESULT = "/api/common/uploadGameResult";
    static inline const std::string API_SAVEFILE = "/api/common/gameResult/";
    static inline const std::string API_SAVECGX = "/api/common/userFile/";
    static inline const std::string API_UPLOADCALIBRATIONKVT = "/api/common/mentalStateSession";
    static inline const std::string API_UPLOADMENTALSTATESESSION = "/api/common/uploadMentalStateSession";
    static inline const std::string API_QUERYRESULT = "/api/common/queryGameResults";
    static inline const std::string API_USERGAMESTATE = "/api/common/gameState";
    static inline const std::string API_QUERYHIGHESTSCORE = "/api/common/queryHighestScore";
    static inline const std::string API_QUERYLATESTSCORE = "/api/common/queryLatestScores";
    static inline const std::string API_QUERYANALYSISDATA = "/api/common/queryGameResultAggregation";
    static inline const std::string API_UPDATEANALYSISDATA = "/api/common/updateGameResultAggregation";
    static inline const std::string API_QUERYTIMEPLAYED = "/api/common/queryTimePlayed";
    static inline const std::string API_ASSESSMENTRECORD = "/api/myAssessmentRecords";
    static inline const std::string API_UPDATEASSESSMENTRECORD = "/api/updateMyAssessmentRecords";
    static inline const std::string API_DELETEASSESSMENTRECORD = "/api/deleteMyAssessmentRecords";
    static inline const std::string API_QUERYTRAININGPROGRAMMES = "/api/trainingProgrammes";
    static inline const std::string API_TRAININGRECORDS = "/api/myTrainingRecords";
    static inline const std::string API_UPDATETRAININGRECORD = "/api/updateMyTrainingRecords";
    static inline const std::string API_GETACTIVENOTICES = "/api/common/activeNotices";

    /// The key of the token in the reply to a log-in.
    static inline const std::string ACCESS_TOKEN = "access_token";
};
